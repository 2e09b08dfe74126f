import type { Change } from "./realtime/change";
import type { Channels } from "./realtime/channels";

/** Refuses further tries of somebody until the time since their first has passed. */
export interface Limit {
  /** Counts one try, or several; false when there were too many. */
  allows(who: string, tries?: number): boolean | Promise<boolean>;
  forget(who: string): void | Promise<void>;
}

export type Stop = () => Promise<void>;

export interface Listener {
  /** There are changes to take. */
  changed(): void;
  /** Nobody knows what was said meanwhile: all pages have to come back and read anew. */
  cutOff(): void;
}

/**
 * What the backends on one database have in common. The embedded database has a single backend, in whose memory all of it
 * lies; those on a server meet in the database.
 */
export interface Shared {
  /** Who is in which channel, and what they tell each other there. */
  readonly channels: Channels;
  limit(name: string, most: number, seconds: number): Limit;
  /** The next changes of which the pages of this backend haven't heard, oldest first. */
  takeChanges(most: number): Promise<Change[]>;
  /** From now on this backend is one of them. Gives back what ends that. */
  enter(listener: Listener): Promise<Stop>;
  /** Starts what one backend does for all, as soon as nobody else does it. */
  follow(start: () => Stop): Promise<Stop>;
}
