import { ArrowRight } from "lucide-react";
import { Link } from "react-router";
import { buttonVariants } from "~/ui/button";

/** Shown in place of the buttons where a payment is decided on another page. */
export const DecideLink = () => (
  <Link to="/admin/payments" title="Crypto Payments" className={buttonVariants({ variant: "outline", size: "sm" })}>
    {/* On tablets a row has no room for it. */}
    <span className="in-[td]:sm:max-xl:sr-only">Crypto Payments</span> <ArrowRight aria-hidden />
  </Link>
);
