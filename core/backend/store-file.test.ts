/*
 * Checks that the ending keeps its case, may be empty, and loses "#".
 */
import { expect, it } from "vitest";
import { extensionOf } from "./store-file";

it.each([
  ["me.at.sea.PNG", "PNG"],
  ["portrait", "portrait"],
  ["portrait.", ""],
  ["Scan #2", "Scan 2"],
])("the file %s ends in %j", (name, extension) => expect(extensionOf(name)).toBe(extension));
