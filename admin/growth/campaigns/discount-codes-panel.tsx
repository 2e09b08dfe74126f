/*
 * Lists the discount codes in a table and opens the dialogs that create or edit them. The table's
 * columns receive the setter for the edited code, so a click on a row's pencil stores that row and
 * thereby mounts the edit dialog. Closing it clears the row again.
 */
import { Copy, Pencil, Plus, Tag } from "lucide-react";
import { useState } from "react";
import { QueryTable } from "~/admin/query-table";
import { copyAndSay } from "~/core/copy-and-say";
import { Button } from "~/ui/button";
import type { Column } from "~/ui/data-table";
import { calendarDay, fullDay } from "~/ui/format/dates";
import { ActiveBadge, ActiveButton } from "./active-button";
import { type DiscountCode, discountText, limitText, useDiscountCodes } from "./campaigns";
import { CreateDiscountCodeDialog, EditDiscountCodeDialog } from "./discount-code-dialog";

/** The codes that customers can enter. The backend decides at each purchase whether one is accepted. */
export function DiscountCodesPanel() {
  // Only a flag, because the create dialog stays mounted and keeps its typed values while hidden.
  const [isCreating, setCreating] = useState(false);
  // Holds the row as it was when the pencil was clicked. The edit dialog is mounted only while
  // this is set, so its form starts from the chosen code each time.
  const [edited, edit] = useState<DiscountCode>();
  return (
    <>
      <QueryTable
        title="Discount Codes"
        name="Discount codes"
        awaited="discount codes..."
        icon={Tag}
        actions={
          <Button size="sm" variant="outline" onClick={() => setCreating(true)}>
            <Plus aria-hidden />
            Create Code
          </Button>
        }
        query={useDiscountCodes()}
        columns={columnsWith(edit)}
        empty={{ icon: Tag, title: "No discount codes yet. Create your first code!" }}
      />
      <CreateDiscountCodeDialog open={isCreating} onOpenChange={setCreating} />
      {edited && <EditDiscountCodeDialog code={edited} onClose={() => edit(undefined)} />}
    </>
  );
}

/**
 * A function, because the edit button in the last column needs the panel's setter.
 */
const columnsWith = (edit: (code: DiscountCode) => void): Column<DiscountCode>[] => [
  { head: "Code", cell: ({ code }) => <Code code={code} /> },
  {
    head: "Discount",
    cell: ({ discount_type, discount_value }) => (
      <span className="figure font-semibold text-foreground">{discountText(discount_type, discount_value)}</span>
    ),
  },
  {
    head: "Usage",
    // A count of null is shown as 0, so a code with no recorded uses and no limit reads "0 / ∞",
    // and one used 3 times out of 50 reads "3 / 50".
    cell: ({ current_uses, max_uses }) => (
      <span className="figure whitespace-nowrap">
        {current_uses ?? 0} / {limitText(max_uses)}
      </span>
    ),
  },
  {
    head: "Valid Until",
    // The null check comes first, so only a real date reaches calendarDay.
    cell: ({ valid_until }) => (valid_until ? fullDay(calendarDay(valid_until)) : "No expiry"),
  },
  { head: "Status", cell: ({ is_active }) => <ActiveBadge isActive={is_active} /> },
  {
    head: "Actions",
    isEnd: true,
    cell: (code) => (
      <>
        <ActiveButton table="discount_codes" row={code} of={code.code} done="Discount code updated successfully" />
        <Button
          variant="ghost"
          size="icon"
          title="Edit"
          aria-label={`Edit code ${code.code}`}
          onClick={() => edit(code)}
        >
          <Pencil aria-hidden />
        </Button>
      </>
    ),
  },
];

/**
 * A long code is cut off on screen, but the tooltip and the copy button both use the full text.
 */
const Code = ({ code }: { code: string }) => (
  <span className="inline-flex items-center gap-1">
    <code title={code} className="max-w-48 truncate rounded-sm bg-muted px-2 py-1 font-mono text-foreground">
      {code}
    </code>
    <Button
      variant="ghost"
      size="icon-sm"
      title="Copy"
      aria-label={`Copy code ${code}`}
      onClick={() => copyAndSay(code, "Code copied to clipboard")}
    >
      <Copy aria-hidden />
    </Button>
  </span>
);
