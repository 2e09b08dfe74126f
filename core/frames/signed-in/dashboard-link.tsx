import { Link } from "react-router";
import { cn } from "~/ui/cn";
import { Wordmark } from "~/ui/wordmark";

interface DashboardLinkProps {
  /** Edge length of the mark in pixels. */
  mark: number;
  markOnly?: boolean;
  onClick?: () => void;
  className?: string;
}

/** The brand inside the signed-in frame leads to the user's own first page. */
export function DashboardLink({ mark, markOnly = false, onClick, className }: DashboardLinkProps) {
  return (
    <Link
      to="/dashboard"
      aria-label="Vornacle dashboard"
      onClick={onClick}
      className={cn("reach flex shrink-0 items-center gap-2 rounded-sm", className)}
    >
      <img src="/vornacle-mark.png" alt="" width={mark} height={mark} style={{ width: mark, height: mark }} />
      {!markOnly && <Wordmark />}
    </Link>
  );
}
