import { ArrowRight } from "lucide-react";
import { Link } from "react-router";
import { buttonVariants } from "~/ui/button";

/** Stands where a row of the books can't be decided: its payment waits on a page of its own. */
export const DecideLink = () => (
  <Link to="/admin/payments" className={buttonVariants({ variant: "outline", size: "sm" })}>
    Crypto Payments <ArrowRight aria-hidden />
  </Link>
);
