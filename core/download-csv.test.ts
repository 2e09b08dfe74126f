import { expect, it } from "vitest";
import { csvText } from "./download-csv";

it.each([
  ["plain text", "plain text"],
  ["Lind, Mara", '"Lind, Mara"'],
  ['the "big" one', '"the ""big"" one"'],
  ["two\nlines", '"two\nlines"'],
  // A formula would run when staff open the file in a spreadsheet.
  ["=HYPERLINK(A1)", `"'=HYPERLINK(A1)"`],
  ["@SUM(1,2)", `"'@SUM(1,2)"`],
  // Some spreadsheets separate by semicolons or tabs, also inside quotes that don't begin the line.
  ["Ann Lee;=1+1;x", `"Ann Lee;'=1+1;x"`],
  ["Ann\t+1+1", `"Ann\t'+1+1"`],
  ["Ann\r\n@SUM(1)", `"Ann\r\n'@SUM(1)"`],
  ['Ann;"=1+1', `"Ann;""'=1+1"`],
  ["-1\n*2", `"'-1\n*2"`],
  ["forex; gold", '"forex; gold"'],
  ["-25.5", "-25.5"],
  ["-", "-"],
  ["", ""],
])("writes %j as %s", (value, field) => expect(csvText([["Name"], [value]])).toBe(`Name\n${field}`));

it("quotes whole columns where a file is known to have them so, but not their heads", () =>
  expect(
    csvText(
      [
        ["ID", "Name"],
        ["1", "Spring"],
      ],
      ["Name"],
    ),
  ).toBe('ID,Name\n1,"Spring"'));
