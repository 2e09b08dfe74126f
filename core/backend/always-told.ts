/** The database's code for a text that is too long for its column. */
export const tooLong = "22001";

/** Its code for a name that somebody may not take. */
export const refusedName = "23NAM";

/**
 * Whether the person who sent the request has to do something about the error: wait, write less, or choose another
 * name. They are told so in any case, since only the error says which.
 */
export const isAlwaysTold = (error: object): boolean =>
  "code" in error && ["over_request_rate_limit", "too_large", tooLong, refusedName].includes(String(error.code));
