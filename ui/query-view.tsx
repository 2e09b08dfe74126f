import { isValidElement, type ReactElement, type ReactNode } from "react";
import { ErrorPanel, type ErrorPanelProps } from "./error-panel";
import { remedyOf } from "./remedy";

/** As much of a query as is needed to show it. */
type Query<Data> = { data: Data | undefined; error: unknown; refetch: () => unknown };

type FailedWords = Pick<ErrorPanelProps, "title" | "description" | "icon" | "className">;

type QueryViewProps<Data> = {
  query: Query<Data>;
  loading: ReactNode;
  /** Shown when the data is empty. */
  empty?: ReactNode;
  /** By default a list without rows is empty; a missing record always is. */
  isEmpty?: (data: NonNullable<Data>) => boolean;
  /**
   * Words for the error panel, such as `{ title: "Couldn't load signals" }`, or an element to show in its place. Null
   * shows nothing.
   */
  failed?: FailedWords | ReactElement | null;
  children: (data: NonNullable<Data>) => ReactNode;
};

/**
 * Shows a query while it loads, after it has failed, when it has found nothing, and with its data. Data that is there
 * stays when reading it again fails.
 */
export function QueryView<Data>({
  query,
  loading,
  empty,
  isEmpty = hasNoRows,
  failed,
  children,
}: QueryViewProps<Data>) {
  const { data, error, refetch } = query;
  if (data === undefined && error) {
    if (failed === null) return null;
    if (isValidElement(failed)) return remedyOf(error) ? <ErrorPanel error={error} /> : failed;
    return <ErrorPanel error={error} onRetry={() => refetch()} {...failed} />;
  }
  if (data === undefined) return loading;
  if (data === null) return empty;
  return empty !== undefined && isEmpty(data) ? empty : children(data);
}

const hasNoRows = (data: unknown) => Array.isArray(data) && data.length === 0;
