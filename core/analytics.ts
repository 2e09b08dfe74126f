import { mayCount } from "./chrome/cookie-decision";

type Metadata = Record<string, string | number | boolean | null>;

/** Records a product event, if its user has agreed. Nobody waits for it, and a failure is only a line in the console. */
export function logAnalyticsEvent(type: string, name: string, metadata: Metadata = {}): void {
  if (!mayCount()) return;
  const warn = (reason: string) => console.warn(`Analytics [${name}] failed:`, reason);
  import("./backend/client")
    .then(({ getBackendClient }) =>
      getBackendClient().rpc("log_analytics_event", {
        _metric_type: type,
        _metric_name: name,
        _metric_value: 1,
        _metadata: metadata,
      }),
    )
    .then(({ error }) => {
      if (error) warn(error.message);
    })
    .catch((error: Error) => warn(error.message));
}

export const logActivation = (name: string, metadata?: Metadata): void =>
  logAnalyticsEvent("activation", name, metadata);
