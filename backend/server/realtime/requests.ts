/*
 * Describes in zod the payloads for joining, renewing a token, presence and broadcasts. Keys not
 * named here are dropped by parsing.
 */
import { z } from "zod";
import { wish } from "./bindings";
import { shortText } from "./frames";

/** The payloads that pages send over the socket. */
export const joinRequest = z.object({
  access_token: z.string().nullish(),
  config: z
    .object({
      broadcast: z.object({ self: z.boolean().optional() }).optional(),
      presence: z.object({ key: shortText.optional(), enabled: z.boolean().optional() }).optional(),
      postgres_changes: z.array(wish).optional(),
    })
    .default({}),
});

export const tokenRequest = z.object({ access_token: z.string().nullish() });

/**
 * The payload may be null or left out, but otherwise must be an object, while a broadcast may
 * carry any value.
 */
export const presenceRequest = z.object({
  event: z.string(),
  payload: z.record(z.string(), z.unknown()).nullish(),
});

export const broadcastRequest = z.object({ event: z.string(), payload: z.unknown() });
