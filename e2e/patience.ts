import { bounds } from "../backend/server/bounds";

// Twelve busy journeys make a machine ten times slower, and none of them is about requests that take too long.
Object.assign(bounds.seconds, { embedded: "7 s", turn: "10 s" });
