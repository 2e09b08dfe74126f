type Metadata = Record<string, string | number | boolean | null>;

/** Records a product event. Nobody waits for it, and its failure is only a line in the console. */
export function logAnalyticsEvent(type: string, name: string, metadata: Metadata = {}): void {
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
