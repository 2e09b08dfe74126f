/*
 * Offers the account currencies as a row of choices, labelled by code alone or with the symbol in
 * front. The parent holds the chosen code, so a click shows only after `onChange` has led to a new
 * `value`.
 */
import { ChoiceRow } from "~/tools/calculator/choices";
import { type AccountCurrency, accountCurrencies, accountSymbols } from "./account-currencies";

interface AccountCurrencyRowProps {
  value: AccountCurrency;
  onChange: (code: AccountCurrency) => void;
  /** "$ USD" instead of "USD". */
  hasSymbols?: boolean;
}

/** The choice of the currency for the result. */
export const AccountCurrencyRow = ({ value, onChange, hasSymbols }: AccountCurrencyRowProps) => (
  <ChoiceRow
    label="Account Currency"
    value={value}
    options={accountCurrencies.map((code) => [code, hasSymbols ? `${accountSymbols[code].trim()} ${code}` : code])}
    onChange={onChange}
    phoneColumns={4}
  />
);
