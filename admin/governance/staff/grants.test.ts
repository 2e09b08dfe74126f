/*
 * Checks that switched rights are recorded and laid over the stored ones without disturbing
 * anything else.
 */
import { expect, it } from "vitest";
import { countGranted, type Grant, noGrant, withFlag, withSwitched } from "./grants";

/**
 * Starts from `noGrant`, so flags that aren't named are false rather than absent, as `toEqual`
 * needs for a full grant.
 */
const granted = (...flags: (keyof Grant)[]) => ({
  ...noGrant,
  ...Object.fromEntries(flags.map((flag) => [flag, true])),
});

it.each([
  [[], "can_edit", true, ["can_view", "can_edit"]],
  [[], "can_delete", true, ["can_view", "can_delete"]],
  [["can_view", "can_edit"], "can_view", false, ["can_edit"]],
  [["can_view", "can_edit"], "can_edit", false, ["can_view"]],
] as [(keyof Grant)[], keyof Grant, boolean, (keyof Grant)[]][])(
  "with %j, %s set to %s leaves %j",
  (before, flag, isOn, after) => {
    // The second module has no rights and must stay so, which also keeps the count at 1.
    const grants = { kyc: granted(...before), audit: noGrant };
    const changed = withSwitched(grants, withFlag({}, "kyc", flag, isOn));
    expect(changed).toEqual({ kyc: granted(...after), audit: noGrant });
    expect(countGranted(changed)).toBe(1);
  },
);

it("keeps to the flags that were switched when others change the rest", () => {
  const switched = withFlag({}, "kyc", "can_delete", true);
  expect(withSwitched({ kyc: granted("can_view", "can_edit") }, switched)).toEqual({
    kyc: granted("can_view", "can_edit", "can_delete"),
  });
  // With nothing stored, the same switches give only delete and the view that came with it. Edit
  // was true above just because it was stored.
  expect(withSwitched({}, switched)).toEqual({ kyc: granted("can_view", "can_delete") });
});
