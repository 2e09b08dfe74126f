/*
 * Runs the page checks on pages opened without an account.
 */
import { checkPages } from "./page-checks";

checkPages("visitors");
