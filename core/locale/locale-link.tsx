import type { ComponentProps } from "react";
import { Link } from "react-router";
import { useLocale } from "use-intl/react";
import type { Address } from "./addresses";
import { withLocale } from "./routing";

/** A link to a page of the site; the active locale's prefix is written where one is needed. */
export function LocaleLink({ to, ...rest }: Omit<ComponentProps<typeof Link>, "to"> & { to: Address }) {
  return <Link to={withLocale(to, useLocale())} {...rest} />;
}
