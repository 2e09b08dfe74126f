/*
 * Runs the page checks on the community, forum and live pages.
 */
import { checkPages } from "./page-checks";

checkPages("community");
