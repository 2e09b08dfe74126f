import { bounds } from "../backend/server/bounds";

// Gives requests more time: twelve journeys at once make a machine ten times slower, and none of them tests such
// limits.
Object.assign(bounds.seconds, { embedded: "7 s", turn: "10 s" });
