// What nodes are, for cameras, contacts and queries.
#pragma once

namespace orbitfall {

enum Layer { WorldLayer, InterfaceLayer, PlayerLayer, PlayerBulletLayer, EnemyLayer, EnemyBulletLayer, ItemLayer, SensorLayer };
constexpr unsigned MaskOf(Layer layer) { return 1u << layer; }
template <class... L>
constexpr unsigned MaskOf(Layer first, L... more) { return MaskOf(first) | MaskOf(more...); }

enum Tag { Untagged, ItemTag, EnemyTag, BossTag, ShieldTag, PlayerTag, MainCameraTag };

}  // namespace orbitfall
