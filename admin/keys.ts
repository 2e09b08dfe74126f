/** How the cached reads of this area begin; `signals/keys.ts` says what for. */
export const adminKeys = {
  access: ["is-admin"],
  fullAccess: ["has-full-access"],
  moduleAccess: ["my-module-access"],
} as const;
