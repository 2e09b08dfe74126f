/*
 * Finds the user whom the address names and shows the public card, or a notice if there is none or
 * the read fails. Two things load side by side: the user's data and the code of the card. The
 * outer `QueryView` waits for the user, the inner one for the code, and both use the same
 * skeleton, so the change from one to the other isn't seen.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleAlert, Users } from "lucide-react";
import { Link } from "react-router";
import { PublicNotice } from "~/core/chrome/public-notice";
import { late, useLate } from "~/core/late";
import { useRealParam } from "~/core/locale/use-real-param";
import { useHydrated } from "~/core/use-hydrated";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { publicUser } from "./public-user";

/** Fetched while the user is being read. */
const view = late(() => import("./public-user-profile").then((file) => file.PublicUserProfile));

/** A user's public card, found by handle or by id. */
export function PublicUserProfilePage() {
  const identifier = useRealParam("username");
  // Before hydration a missing identifier may only mean that the address hasn't been read yet, so
  // it isn't taken for an unknown user.
  const isHydrated = useHydrated();
  const profile = useLate(view);
  // Without an identifier the query is skipped and stays pending for good. That is why the
  // `loading` slot has to hold `NotFound` after hydration: a skeleton there would never go away.
  return (
    <QueryView
      query={useQuery(publicUser(identifier))}
      loading={identifier || !isHydrated ? <Loading /> : <NotFound />}
      empty={<NotFound />}
      failed={<Failed />}
    >
      {(user) => (
        <QueryView query={profile} loading={<Loading />} failed={<Failed />}>
          {(PublicUserProfile) => <PublicUserProfile user={user} identifier={identifier ?? user.user_id} />}
        </QueryView>
      )}
    </QueryView>
  );
}

/**
 * Stands for both failures, that of the user's data and that of the card's code.
 */
const Failed = () => (
  <PublicNotice
    icon={CircleAlert}
    iconClass="text-destructive"
    title="Failed to load profile"
    text="Please try again later."
  >
    <GoHome />
  </PublicNotice>
);

const NotFound = () => (
  <PublicNotice icon={Users} title="User not found" text="This user profile does not exist.">
    <GoHome />
  </PublicNotice>
);

const GoHome = () => (
  <Button asChild variant="outline" size="sm">
    <Link to="/">Go Home</Link>
  </Button>
);

const Loading = () => (
  <>
    <div className="sticky top-0 border-b bg-card pt-(--top-inset)">
      <div className="mx-auto flex h-12 max-w-xl items-center px-4">
        <Skeleton className="h-4 w-28" />
      </div>
    </div>
    <main className="mx-auto w-full max-w-xl px-3 pt-4 sm:px-4">
      <h1 className="sr-only">User Profile</h1>
      <Card role="status" aria-label="Loading profile" className="flex flex-col items-center gap-3 p-6">
        <Skeleton className="size-24 rounded-full" />
        <Skeleton className="h-6 w-40" />
        <Skeleton className="h-4 w-28" />
      </Card>
    </main>
  </>
);
