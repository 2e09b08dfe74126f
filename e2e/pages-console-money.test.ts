/*
 * Runs the page checks on the admin pages matching `consoleMoney`.
 */
import { checkPages } from "./page-checks";

checkPages("console-money");
