// @vitest-environment jsdom
import { cleanup, render, screen, within } from "@testing-library/react";
import userEvent from "@testing-library/user-event";
import { useState } from "react";
import { afterEach, expect, it, vi } from "vitest";
import { BulkBar } from "./bulk-bar";
import { DataTable } from "./data-table";
import type { Selection } from "./table-selection";

afterEach(cleanup);

const post = (id: string) => ({ id, title: `Post ${id}` });
const columns = [{ head: "Title", cell: ({ title }: { title: string }) => title }];

/**
 * What a case says of the selection, and the ids it begins with. `Posts` adds `ids` and `onChange`
 * itself.
 */
type Start = Omit<Selection<{ id: string }>, "ids" | "onChange"> & { selected: string[] };

/**
 * Keeps the selection as a page would, and writes it into an `output`, which has the role
 * `status`. The ids stand in the set's order, so the cases check that as well.
 */
function Posts({ selected, ...selection }: Start) {
  const [ids, setIds] = useState<ReadonlySet<string>>(new Set(selected));
  return (
    <>
      <DataTable
        name="Posts"
        rows={["a", "b", "c"].map(post)}
        columns={columns}
        selection={{ ids, onChange: setIds, ...selection }}
      />
      <output>{[...ids].join(" ")}</output>
    </>
  );
}

// "other" is selected but has no row here. Starting from "other a", "Select all" leaves "a b c",
// and a second press leaves nothing. With `keepsOthers` the same presses leave "other a b c" and
// then "other".
it.each<Start & { boxes: string[]; leaves: string }>([
  { selected: [], boxes: ["Select Post b", "Select Post c", "Select Post b"], leaves: "c" },
  { selected: ["other", "a"], boxes: ["Select all"], leaves: "a b c" },
  { selected: ["other", "a"], boxes: ["Select all", "Select all"], leaves: "" },
  { selected: ["other", "a"], keepsOthers: true, boxes: ["Select all"], leaves: "other a b c" },
  { selected: ["other", "a"], keepsOthers: true, boxes: ["Select all", "Select all"], leaves: "other" },
  // The head's box is ticked when all rows that can be selected are.
  { selected: ["a", "c"], canSelect: ({ id }) => id !== "b", boxes: ["Select all"], leaves: "" },
  { selected: [], canSelect: ({ id }) => id !== "b", boxes: ["Select Post b", "Select all"], leaves: "a c" },
])("$boxes after [$selected] leaves [$leaves] selected", async ({ boxes, leaves, ...start }) => {
  render(<Posts {...start} />);
  // One after the other, since each press has to meet the boxes as the one before has left them.
  for (const name of boxes) await userEvent.click(screen.getByRole("checkbox", { name }));
  expect(screen.getByRole("status").textContent).toBe(leaves);
});

it("draws further rows of a long table only when somebody comes near, and still tells how many there are", () => {
  // jsdom has no `IntersectionObserver`. This one never reports anything, so nobody ever comes
  // near the further rows.
  vi.stubGlobal(
    "IntersectionObserver",
    class {
      observe() {}
      disconnect() {}
    },
  );
  const rows = Array.from({ length: 5000 }, (_, at) => post(`${at}`));
  const { rerender } = render(<DataTable name="Posts" rows={rows} columns={columns} />);
  const table = screen.getByRole("table", { name: "Posts" });
  // The room kept for the other rows is a `tr` too, but `aria-hidden` keeps it out of this count.
  expect(within(table).getAllByRole("row").length).toBeLessThan(100);
  // 5000 rows and the head. The table states the number because some rows aren't drawn.
  expect(table.getAttribute("aria-rowcount")).toBe("5001");
  rerender(<DataTable name="Posts" rows={[]} columns={columns} empty="Nothing found" />);
  expect(document.body.textContent).toBe("Nothing found");
});

/**
 * Both buttons vanish when pressed: "Approve" goes with its row, "Clear" with the selection it is
 * for.
 */
function Queue() {
  const [rows, setRows] = useState([post("a")]);
  const [ids, setIds] = useState<ReadonlySet<string>>(new Set(["a"]));
  // Approving leaves "a" among the selected ids. The table therefore has to notice that the
  // focused button has left the document, as the selection doesn't fall to 0.
  const approve = (
    <button type="button" onClick={() => setRows([])}>
      Approve
    </button>
  );
  return (
    <>
      <DataTable
        name="Posts"
        rows={rows}
        columns={[...columns, { head: "Actions", cell: () => approve }]}
        selection={{ ids, onChange: setIds }}
        empty={<p>Nothing waits</p>}
      />
      <BulkBar count={ids.size}>
        <button type="button" onClick={() => setIds(new Set())}>
          Clear
        </button>
      </BulkBar>
    </>
  );
}

// Each case names the button and a text within the element that should get the focus: what `empty`
// shows once the rows are gone, and otherwise the table.
it.each([
  ["Approve", "Nothing waits"],
  ["Clear", "Post a"],
])("%s takes itself away, but nobody's place in the list", async (name, list) => {
  render(<Queue />);
  await userEvent.click(screen.getByRole("button", { name }));
  expect(screen.queryByRole("button", { name })).toBeNull();
  // The focus falls to the body when the element that has it is removed, and somebody at the
  // keyboard would lose their place.
  expect(document.activeElement).not.toBe(document.body);
  expect(document.activeElement?.textContent).toContain(list);
});

/**
 * A decided row stays in the list and loses just its button, so neither the number of rows nor a
 * selection changes.
 */
function Requests() {
  const [waiting, setWaiting] = useState(["a", "b"]);
  const decide = (row: { id: string }) => setWaiting(waiting.filter((id) => id !== row.id));
  const cell = (row: { id: string }) =>
    waiting.includes(row.id) && (
      <button type="button" onClick={() => decide(row)}>
        Approve {row.id}
      </button>
    );
  // Rows and columns are made anew on each drawing. The rows are memoised, and would keep their
  // old buttons if all their props stayed the same.
  return <DataTable name="Requests" rows={["a", "b"].map(post)} columns={[...columns, { head: "Actions", cell }]} />;
}

it("takes over the focus of a button that leaves when its row has been decided", async () => {
  render(<Requests />);
  await userEvent.click(screen.getByRole("button", { name: "Approve a" }));
  // The frame around the table has a `tabIndex` of -1: code can focus it, but the Tab key passes
  // it by.
  expect(document.activeElement).toBe(screen.getByRole("table").closest("[tabindex]"));
});
