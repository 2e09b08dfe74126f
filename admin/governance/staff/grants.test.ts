import { expect, it } from "vitest";
import { type Grant, grantedModules, noGrant, withFlag } from "./grants";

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
  (before, flag, isOn, after) => expect(withFlag(granted(...before), flag, isOn)).toEqual(granted(...after)),
);

it("stores only modules with something granted", () =>
  expect(grantedModules({ kyc: noGrant, audit: granted("can_edit") })).toEqual([
    { module: "audit", can_view: false, can_edit: true, can_delete: false },
  ]));
