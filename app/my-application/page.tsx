/*
 * Names the page on which an applicant follows their own provider application.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({ title: "My Application", description: "Track and manage your Vornacle provider application." });

export { MyApplicationPage as default } from "~/provider/my-application/my-application-page";
