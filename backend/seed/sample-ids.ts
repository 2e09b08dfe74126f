import { createHash } from "node:crypto";

/** The id of a sample row is made from its name, so that it stays the same whatever else the sample data gains. */
export function idOf(name: string): string {
  const hex = createHash("sha256").update(name).digest("hex");
  return [hex.slice(0, 8), hex.slice(8, 12), `4${hex.slice(13, 16)}`, `8${hex.slice(17, 20)}`, hex.slice(20, 32)].join(
    "-",
  );
}

/** Rows of the sample data that pictures, journeys and tests may rely on. */
export const sampleIds = {
  users: {
    follower: idOf("user/follower"),
    trader: idOf("user/trader"),
    pro: idOf("user/pro"),
    elite: idOf("user/elite"),
    provider: idOf("user/provider"),
    moderator: idOf("user/moderator"),
    admin: idOf("user/admin"),
    seniorAdmin: idOf("user/senior-admin"),
    kycViewer: idOf("user/kyc-viewer"),
    formerStaff: idOf("user/former-staff"),
  },
  /** The `providers` row of provider@. */
  provider: idOf("provider/northline"),
  /** A running free signal of that provider. */
  openSignal: idOf("signal/northline/EUR/USD"),
  /** A running premium signal of that provider; trader@, pro@ and elite@ subscribe, follower@ does not. */
  premiumSignal: idOf("signal/northline/GBP/USD"),
  /** The latest closed signal of that provider. */
  closedSignal: idOf("signal/northline/1"),
  /** A chat group with follower@, trader@, pro@ and provider@ in it. */
  group: idOf("group/london-open"),
  /** The broadcast channel of that provider. */
  channel: idOf("channel/northline"),
  /** The conversation of that provider's open forum group. */
  forumTopic: idOf("topic/northline-floor"),
  /** A live stream that is on air, and one that has ended. */
  liveStream: idOf("stream/northline/live"),
  endedStream: idOf("stream/northline/review"),
};
