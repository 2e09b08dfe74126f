import { expect, it } from "vitest";
import { extensionOf } from "./store-file";

it.each([
  ["me.at.sea.PNG", "PNG"],
  ["portrait", "portrait"],
  ["portrait.", ""],
])("the file %s ends in %j", (name, extension) => expect(extensionOf(name)).toBe(extension));
