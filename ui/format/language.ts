/**
 * The language in which pages write numbers and dates, whatever the device is set to. Otherwise a page could say both
 * 1.250 and 1,250.
 */
export const pageLanguage = "en-US";
