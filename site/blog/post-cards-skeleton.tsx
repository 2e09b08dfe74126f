/*
 * Holds the place of the posts while they load, with six grey cards in the same grid.
 */
import { Card } from "~/ui/card";
import { Skeleton } from "~/ui/skeleton";
import { postGrid } from "./post-card";

/**
 * The upper block has the 3:1 shape of a card without a picture.
 */
export const PostCardsSkeleton = () => (
  <div role="status" aria-label="Loading posts" className={postGrid}>
    {["a", "b", "c", "d", "e", "f"].map((key) => (
      <Card key={key} className="overflow-hidden">
        <Skeleton className="aspect-3/1 rounded-none" />
        <div className="flex flex-col gap-3 p-4 pb-8">
          <Skeleton className="h-4 w-24" />
          <Skeleton className="h-5" />
          <Skeleton className="h-4 w-3/4" />
        </div>
      </Card>
    ))}
  </div>
);
