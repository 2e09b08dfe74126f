/** Goes along to `/auth`, where the form for a new account opens then. The address stays the same. */
export const toRegister = { mode: "register" };
