/*
 * Runs the page checks on the remaining pages for signed-in users.
 */
import { checkPages } from "./page-checks";

checkPages("members");
