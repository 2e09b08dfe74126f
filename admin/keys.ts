/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const adminKeys = {
  access: ["is-admin"],
} as const;
