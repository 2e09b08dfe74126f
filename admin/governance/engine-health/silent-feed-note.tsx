/*
 * Shows an alert for each unresolved report of a silent price feed, and nothing while there is no
 * data, be it loading or a failed first read.
 */
import { useQuery } from "@tanstack/react-query";
import { TriangleAlert } from "lucide-react";
import { Alert, AlertDescription, AlertTitle } from "~/ui/alert";
import { silentFeed } from "./engine-reads";

export const SilentFeedNote = () =>
  useQuery(silentFeed).data?.map(({ id, title, description }) => (
    <Alert key={id} variant="destructive">
      <TriangleAlert aria-hidden className="size-4" />
      <AlertTitle>{title}</AlertTitle>
      <AlertDescription>{description}</AlertDescription>
    </Alert>
  ));
