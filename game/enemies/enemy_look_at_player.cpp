#include "game/enemies/enemy_look_at_player.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"

namespace orbitfall {

void Enemy_LookAtPlayer::Shown() {
    leftToDefault = false;
    lerpSpeed = lerpSpeedFisrt ? 0 : lerpAngleSpeed;
    rotation = local ? Part().LocalAngle() : Part().Angle();
    checkTarget = onCheck;
}

void Enemy_LookAtPlayer::Frame() {
    if (leftToDefault) return Return();
    if (const GP_Datas* battle = GP_Datas::Instance(); !target && battle) target = battle->player;
    if (checkTarget && target) RotateToTarget();
}

void Enemy_LookAtPlayer::RotateToTarget() {
    const Vec2 way = target->Position() - Part().Position();
    float angle = Length(way) < 1e-5f ? 0 : AngleOf(way);
    if (minAngle != maxAngle) angle = ClampAngle(angle, minAngle, maxAngle);
    if (lerpSpeedFisrt) lerpSpeed += (lerpAngleSpeed - lerpSpeed) * std::clamp(lerpDeltaSpeed * Time::Delta(), 0.f, 1.f);
    rotation += std::clamp(lerpSpeed * Time::Delta(), 0.f, 1.f) * TurnBetween(rotation, angle + offsetAngle);
    Part().SetAngle(rotation);
}

void Enemy_LookAtPlayer::LerpToDefault(bool resumes, float speed, const Call<>& whenThere) {
    autoRotate = resumes;
    spdLerpDefault = speed;
    callback = whenThere;
    leftToDefault = true;
}

void Enemy_LookAtPlayer::Return() {
    const float step = spdLerpDefault * Time::Delta(), turn = TurnBetween(rotation, dfAngle);
    rotation = std::abs(turn) < step ? dfAngle : Toward(rotation, rotation + turn, step);
    local ? Part().SetLocalAngle(rotation) : Part().SetAngle(rotation);
    if (rotation != dfAngle) return;
    if (autoRotate) leftToDefault = false;
    callback();
}

float Enemy_LookAtPlayer::ClampAngle(float angle, float from, float to) {
    for (float* a : {&angle, &from, &to}) *a += *a < 0 ? 360 : *a > 360 ? -360 : 0;
    if (to >= from) return std::clamp(angle, from, to);
    return angle > 180 ? std::max(angle, from) : std::min(angle, to);
}

}  // namespace orbitfall
