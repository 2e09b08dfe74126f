/** Whether somebody has done something far too often. Only the backend's own sentence says so, and how long they have to wait. */
export const mustWait = (error: object): boolean => "code" in error && error.code === "over_request_rate_limit";
