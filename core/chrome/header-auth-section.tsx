import { LocaleLink } from "~/core/locale/locale-link";
import { useVisitor } from "~/core/session/use-visitor";
import { Button } from "~/ui/button";
import { late, useLate } from "../late";

const headerAccount = late(() => import("./header-account").then(({ HeaderAccount }) => HeaderAccount));

/** Keeps the room of the two buttons free until it is known who is looking. */
const Waiting = () => (
  <>
    <span className="hidden h-9 w-16 sm:block" />
    <span className="h-9 w-24" />
  </>
);

/** The header's account area. What only a signed-in user sees is loaded for nobody else. */
export function HeaderAuthSection() {
  const visitor = useVisitor();
  const isUser = Boolean(visitor);
  const { data: Account } = useLate(headerAccount, isUser);

  if (isUser && Account) return <Account />;
  if (isUser || visitor === undefined) return <Waiting />;
  return (
    <>
      <Button asChild size="lg" variant="ghost" className="hidden w-16 sm:inline-flex">
        <LocaleLink to="/auth">Login</LocaleLink>
      </Button>
      <Button asChild size="lg" className="w-24 px-0">
        <LocaleLink to="/get-started">Get Started</LocaleLink>
      </Button>
    </>
  );
}
