/*
 * Pins the CSV text for awkward values: quotes, commas, nulls, tiny and huge numbers, a nested
 * record and a text that starts like a formula.
 */
import { expect, it } from "vitest";
import { csvOf } from "./data-export";

it("writes each row into as many cells as there are columns, in the order in which they came", () => {
  // The second row has its keys in another order, yet its cells must follow the first row's
  // columns.
  const rows = [
    { note: 'Said "go", went', exit: null, size: 0.0000001, won: true, signals: { asset: "EUR/USD", entry: 1.1 } },
    { signals: null, note: "=1+1", exit: -1.5, size: 1e21, won: false },
  ];
  expect(csvOf(rows)).toBe(
    [
      "note,exit,size,won,signals",
      '"Said ""go"", went",,0.0000001,true,"{""asset"":""EUR/USD"",""entry"":1.1}"',
      `"'=1+1",-1.5,1000000000000000000000,false,`,
    ].join("\n"),
  );
});
