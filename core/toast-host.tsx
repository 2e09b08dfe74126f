import { useEffect, useState } from "react";
import { late, useLate } from "~/core/late";
import { tellFullFields } from "./tell-full-fields";

/**
 * Milliseconds until the script for toasts is fetched, so that a page can first draw what it was opened for. Earlier
 * messages appear once the script is there.
 */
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
