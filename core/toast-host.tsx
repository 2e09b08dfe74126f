import { useEffect, useState } from "react";
import { late, useLate } from "~/core/late";
import { tellFullFields } from "./tell-full-fields";

/** What is said before it is there appears with it, so a page can draw what it was opened for first. */
const pause = 1000;

const toasts = late(() => import("./toasts").then(({ Toasts }) => Toasts));

/** Where the toasts of every page appear. */
export function ToastHost() {
  const [isDue, setDue] = useState(false);
  const { data: Toasts } = useLate(toasts, isDue);

  useEffect(() => {
    const timer = setTimeout(setDue, pause, true);
    return () => clearTimeout(timer);
  }, []);

  useEffect(tellFullFields, []);

  return Toasts && <Toasts />;
}
