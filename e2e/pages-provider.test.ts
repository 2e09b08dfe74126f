/*
 * Runs the page checks on signed-in pages under "/provider/".
 */
import { checkPages } from "./page-checks";

checkPages("provider");
