/*
 * Checks which name wins and that the year is local.
 */
import { afterEach, expect, it, vi } from "vitest";
import { userLook } from "./user-look";

afterEach(() => vi.unstubAllEnvs());

/**
 * Tokyo is nine hours ahead: 00:30 on 1 January 2026.
 */
const newYearInTokyo = "2025-12-31T15:30:00Z";

it.each([
  ["Ana Maria Silva", "ana", "Ana Maria Silva"],
  ["", "ana", "ana"],
  [null, null, "Anonymous User"],
])("shows %j with the handle %j as %s", (full_name, username, name) => {
  vi.stubEnv("TZ", "Asia/Tokyo");
  expect(userLook({ full_name, username, created_at: newYearInTokyo })).toEqual({ name, joinedYear: 2026 });
});
