// Plane geometry of convex pieces: corners in a row, in either direction.
#pragma once

#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

// The outline itself if it is convex, else its triangles one after the other; `pieces` gets the number of corners of each.
std::vector<Vec2> ConvexPieces(std::vector<Vec2> outline, std::vector<unsigned char>& pieces);

float DistanceToPiece(Vec2 point, const Vec2* piece, int count);  // 0 inside
bool PiecesMeet(const Vec2* a, int countA, const Vec2* b, int countB);

// The first meeting as a share of the way from `from` to `to`; 0 if it starts inside, infinite if there is none.
float LineMeetsCircle(Vec2 from, Vec2 to, Vec2 centre, float radius);
float LineMeetsPiece(Vec2 from, Vec2 to, const Vec2* piece, int count);

}  // namespace orbitfall
