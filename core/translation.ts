import { useMemo } from "react";
import { useMessages, useTranslations } from "use-intl/react";

export type Values = Record<string, string | number | Date | null | undefined>;
export type Translator = (key: string, values?: Values & { defaultValue?: string }) => string;

/** An English default text with its `{name}` placeholders filled. A placeholder without a value stays as written. */
const fillDefault = (text: string, values: Values): string =>
  text.replace(/\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));

/**
 * The package's own check throws an error internally for each missing text, which took half of a page's time to draw.
 */
const isIn = (messages: unknown, path: string): boolean =>
  path.split(".").reduce((part, name) => (part as Record<string, unknown> | undefined)?.[name], messages) !== undefined;

/** Texts of one namespace of the catalogue. A key that the catalogue lacks shows the default given at the call. */
export function useSafeTranslations(namespace: string): Translator {
  const translate = useTranslations(namespace);
  const messages = useMessages();
  return useMemo(
    () =>
      (key, options = {}) => {
        const { defaultValue, ...values } = options;
        if (defaultValue !== undefined && !isIn(messages, `${namespace}.${key}`))
          return fillDefault(defaultValue, values);
        return translate(key, Object.keys(values).length > 0 ? (values as Record<string, string>) : undefined);
      },
    [translate, messages, namespace],
  );
}
