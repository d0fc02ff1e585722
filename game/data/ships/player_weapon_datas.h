// The fixed numbers of each ship's weapon: p9_startShotRate is that of ship 10009. Rates are seconds between shots, speeds units a second,
// bullets numbers of the object pool.
#pragma once

namespace orbitfall {

struct Player_Weapon_Datas {
    static constexpr int p1_idBltNormal = 80001, p1_idBltPowerUp = 80002;
    static constexpr float p1_startShotRate = 0.08f, p1_startBltSpeed = 31, p1_superPowerUpShotRate = 0.05f,
        p1_superPowerUpBltSpeed = 36, p1_speedMainCannonBlt = 18, p1_radiusCheck = 5.6f;
    static constexpr float p2_speedMainCannonBlt = 6, p2_normalLifetime = 0.4f, p2_normalSize = 1.5f, p2_supermodeLifetime = 0.9f;
    static constexpr int p3_idBltNormal = 80007, p3_idBltPowerUp = 80008;
    static constexpr float p3_startShotRate = 0.15f, p3_startBltSpeed = 30, p3_superPowerUpShotRate = 0.12f,
        p3_superPowerUpBltSpeed = 35, p3_speedMainCannonBlt = 18;
    static constexpr float p4_speedMainCannonBlt = 5, p4_radiusCheck = 4.6f, p4_radiusCheckMainCannon = 4.89f;
    static constexpr int p5_idBltNormal = 80104, p5_idBltPowerUp = 80104;
    static constexpr float p5_startShotRate = 0.12f, p5_startBltSpeed = 30, p5_superPowerUpShotRate = 0.12f,
        p5_superPowerUpBltSpeed = 30;
    static constexpr int p7_idBltNormal = 80131, p7_idBltPowerUp = 80131;
    static constexpr float p7_startShotRate = 0.12f, p7_startBltSpeed = 30, p7_superPowerUpShotRate = 0.12f,
        p7_superPowerUpBltSpeed = 30;
    static constexpr int p9_idBltNormal = 88012, p9_idBltPowerUp = 88013;
    static constexpr float p9_startShotRate = 0.1f, p9_startBltSpeed = 20, p9_superPowerUpShotRate = 0.08f, p9_superPowerUpBltSpeed = 25;
    static constexpr int p11_idBltNormal = 88018, p11_idBltPowerUp = 88019;
    static constexpr float p11_startShotRate = 0.08f, p11_startBltSpeed = 31, p11_superPowerUpShotRate = 0.05f,
        p11_superPowerUpBltSpeed = 36, p11_speedMainCannonBlt = 18;
    static constexpr int p13_idBltNormal = 88022, p13_idBltPowerUp = 88023;
    static constexpr float p13_startShotRate = 0.3f, p13_startBltSpeed = 24, p13_superPowerUpShotRate = 0.3f,
        p13_superPowerUpBltSpeed = 26;
    static constexpr int p14_idBltNormal = 88026, p14_idBltPowerUp = 88028;
    static constexpr float p14_startShotRate = 0.075f, p14_startBltSpeed = 12, p14_superPowerUpShotRate = 0.035f,
        p14_superPowerUpBltSpeed = 14;
    static constexpr int p16_idBltNormal = 88041, p16_idBltPowerUp = 88041;
    static constexpr float p16_startShotRate = 0.1f, p16_startBltSpeed = 19, p16_superPowerUpShotRate = 0.05f,
        p16_superPowerUpBltSpeed = 22;
    static constexpr int p17_idBltNormal = 88030, p17_idBltPowerUp = 88031;
    static constexpr float p17_startShotRate = 0.1f, p17_startBltSpeed = 31, p17_superPowerUpShotRate = 0.08f,
        p17_superPowerUpBltSpeed = 36, p17_speedMainCannonBlt = 18;
    static constexpr int p18_idBltNormal = 88032, p18_idBltPowerUp = 88033;
    static constexpr float p18_startShotRate = 0.15f, p18_startBltSpeed = 30, p18_superPowerUpShotRate = 0.12f,
        p18_superPowerUpBltSpeed = 35, p18_speedMainCannonBlt = 50;
    static constexpr float p19_startShotRate = 0.1f, p19_superPowerUpShotRate = 0.015f;
    static constexpr int p20_idBltNormal = 88039, p20_idBltPowerUp = 88040;
    static constexpr float p20_startShotRate = 0.08f, p20_startBltSpeed = 31, p20_superPowerUpShotRate = 0.05f,
        p20_superPowerUpBltSpeed = 36, p20_speedMainCannonBlt = 18;
    static constexpr int p21_idBltNormal = 88045, p21_idBltPowerUp = 88045;
    static constexpr float p21_startShotRate = 0.4f, p21_startBltSpeed = 12, p21_superPowerUpShotRate = 0.2f;
    static constexpr int p22_idBltNormal = 88046, p22_idBltPowerUp = 88047;
    static constexpr float p22_startShotRate = 0.12f, p22_startBltSpeed = 28, p22_superPowerUpShotRate = 0.08f,
        p22_superPowerUpBltSpeed = 32;
    static constexpr int p23_idBltNormal = 88049, p23_idBltPowerUp = 88049;
    static constexpr float p23_startShotRate = 0.4f, p23_startBltSpeed = 15, p23_superPowerUpShotRate = 0.2f,
        p23_superPowerUpBltSpeed = 18;
    static constexpr int p24_idBltNormal = 88052, p24_idBltPowerUp = 88052;
    static constexpr float p24_startShotRate = 0.2f, p24_startBltSpeed = 10, p24_superPowerUpShotRate = 0.1f,
        p24_superPowerUpBltSpeed = 15;
};

}  // namespace orbitfall
