import { useMemo } from "react";
import { useTranslations } from "use-intl/react";

export type Values = Record<string, string | number | Date | null | undefined>;
export type Translator = (key: string, values?: Values & { defaultValue?: string }) => string;

/** An English default text with its `{name}` placeholders filled. A placeholder without a value stays as written. */
const fillDefault = (text: string, values: Values): string =>
  text.replace(/\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));

/** Texts of one namespace of the catalogue. A key that the catalogue lacks shows the default given at the call. */
export function useSafeTranslations(namespace: string): Translator {
  const translate = useTranslations(namespace);
  return useMemo(
    () =>
      (key, options = {}) => {
        const { defaultValue, ...values } = options;
        if (defaultValue !== undefined && !translate.has(key)) return fillDefault(defaultValue, values);
        return translate(key, Object.keys(values).length > 0 ? (values as Record<string, string>) : undefined);
      },
    [translate],
  );
}
