/** Of the pages, whatever the device is set to: otherwise one of them would say both 1.250 and 1,250. */
export const pageLanguage = "en-US";
