/*
 * Checks that only complete http and https addresses count as openable, not scripts, data or
 * relative paths.
 */
import { expect, it } from "vitest";
import { isWebAddress } from "./web-address";

it.each([
  ["https://files.vornacle.test/a.pdf", true],
  ["http://localhost:4401/a.pdf", true],
  ["javascript:alert(1)", false],
  ["data:text/html,<script>", false],
  ["a.pdf", false],
])("opens %s: %s", (address, opens) => expect(isWebAddress(address)).toBe(opens));
