import { ContactPage, contactMeta } from "~/site/contact/contact-page";

export const meta = contactMeta;
export { ContactPage as default };
