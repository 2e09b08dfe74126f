const uuid = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

/** Whether a text from an address can be looked up as an id; the backend refuses to compare anything else with one. */
export const isUuid = (text: string | undefined): text is string => text !== undefined && uuid.test(text);
