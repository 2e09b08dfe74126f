/*
 * Looks up the user's application and offers one of two ways on: the form if there is none, or its
 * status with a link to the details.
 */
import { useQuery } from "@tanstack/react-query";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { Skeleton } from "~/ui/skeleton";
import { applicationStatusStyle } from "./application-status";
import { existingApplication } from "./existing-application";

interface ApplicationLinkProps {
  userId: string;
  /** Closes what the link stands in. */
  onLeave?: () => void;
}

/** Where somebody without a provider account goes on: to the application form, or to where their application stands. */
export function ApplicationLink({ userId, onLeave }: ApplicationLinkProps) {
  const { data: application, isPending } = useQuery(existingApplication(userId));
  // Until the answer is there, a placeholder keeps the form from being offered to somebody who has
  // already applied.
  if (isPending) return <Skeleton className="mt-3 h-10 w-40" />;
  if (!application) {
    return (
      <Button asChild size="lg" className="mt-3">
        <LocaleLink to="/become-a-provider" onClick={onLeave}>
          Become a Provider
        </LocaleLink>
      </Button>
    );
  }
  // The icon is renamed with a capital letter because JSX takes lower-case tags for HTML elements.
  // A status without a style of its own is shown as pending.
  const { icon: Icon, label, color } = applicationStatusStyle(application.status);
  return (
    <>
      <p className={cn("mt-2 flex items-center gap-1.5 text-sm font-semibold", color)}>
        <Icon aria-hidden className="size-4 shrink-0" />
        Your application: {label}
      </p>
      <Button asChild size="lg" className="mt-2">
        <LocaleLink to="/my-application" onClick={onLeave}>
          View My Application
        </LocaleLink>
      </Button>
    </>
  );
}
