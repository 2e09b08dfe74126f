/*
 * Frames a page about payments with a title, its buttons and a row of links to the neighbouring
 * pages. The links come from one table, whose keys are also the values that a page may give as
 * `active` to mark itself. The header gets its group of buttons only if there is a refresh button
 * or the page brings its own. Below the `xl` width the links shrink to icons, with the label kept
 * for screen readers and as a tooltip.
 */
import {
  CreditCard,
  DollarSign,
  FileText,
  type LucideIcon,
  RefreshCw,
  Settings,
  Shield,
  TrendingUp,
  TriangleAlert,
  Users,
} from "lucide-react";
import type { ComponentProps, ReactNode } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { RefreshButton } from "~/admin/refresh-button";
import type { Address } from "~/core/locale/addresses";
import { cn } from "~/ui/cn";

/**
 * The links appear in this order. `satisfies` checks each address against the known ones while `as
 * const` keeps the keys literal, so a misspelt `active` fails to compile. The grid below has nine
 * columns to match the nine entries: a tenth would wrap onto a second row on narrower screens.
 */
const entries = {
  dashboard: ["Dashboard", TrendingUp, "/admin/payments-hub"],
  transactions: ["Transactions", CreditCard, "/admin/transaction-monitoring"],
  gateways: ["Gateways", DollarSign, "/admin/payment-gateways"],
  refunds: ["Refunds & Disputes", RefreshCw, "/admin/refunds"],
  subscriptions: ["Subscriptions", Users, "/admin/subscriptions"],
  fraud: ["Fraud Detection", Shield, "/admin/fraud"],
  recovery: ["Recovery", TriangleAlert, "/admin/payment-recovery"],
  reports: ["Reports", FileText, "/admin/financial-reports"],
  settings: ["Settings", Settings, "/admin/payment-settings"],
} as const satisfies Record<string, [label: string, icon: LucideIcon, address: Address]>;

interface PaymentsSubNavProps {
  title: string;
  description: string;
  note?: string;
  /**
   * A key of the table above, not a label or an address: "refunds" marks the link that reads
   * "Refunds & Disputes".
   */
  active: keyof typeof entries;
  /** The reads that the refresh button repeats. Without them there is no such button. */
  refresh?: ComponentProps<typeof RefreshButton>["reads"];
  /** The page's own buttons. */
  actions?: ReactNode;
  children: ReactNode;
}

/** The frame of the pages about payments: a header and the ways to its neighbours. */
export const PaymentsSubNav = ({
  title,
  description,
  note,
  active,
  refresh,
  actions,
  children,
}: PaymentsSubNavProps) => (
  <AdminPage
    title={title}
    subtitle={description}
    note={note}
    icon={DollarSign}
    actions={
      (refresh || actions) && (
        <>
          {refresh && <RefreshButton reads={refresh} label="Refresh" />}
          {actions}
        </>
      )
    }
  >
    {/* Nine buttons that are wide enough for a finger take the whole width of a phone. */}
    <nav
      aria-label="Payments"
      className="grid grid-cols-9 gap-1 rounded-sm xl:flex bg-muted p-1 max-sm:-mx-3 max-sm:gap-0 max-sm:rounded-none max-sm:px-0"
    >
      {Object.entries(entries).map(([id, [label, Icon, address]]) => {
        // Decided by what the page says of itself and not by the current address, so a page under
        // another address can still mark its section.
        const isActive = id === active;
        // The mark is set twice, as a tint for the eye and as `aria-current` for screen readers.
        // On the other links the attribute is undefined and so left out.
        return (
          <Link
            key={id}
            to={address}
            title={label}
            aria-current={isActive ? "page" : undefined}
            className={cn(
              "flex h-8 min-w-0 items-center justify-center gap-1.5 rounded-sm px-1 text-xs text-muted-foreground xl:flex-auto outline-hidden transition-colors hover:text-foreground focus-visible:ring-2 focus-visible:ring-ring pointer-coarse:h-10",
              isActive && "brand-tint font-semibold",
            )}
          >
            <Icon aria-hidden className="size-3.5 shrink-0" />
            <span className="truncate max-xl:sr-only">{label}</span>
          </Link>
        );
      })}
    </nav>
    {children}
  </AdminPage>
);
