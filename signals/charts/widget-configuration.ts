/** What the chart widget reads from its script element. The reader changes the symbol inside the widget. */
export const widgetConfiguration = (vendorOrigin: string) => ({
  autosize: true,
  symbol: "FX:EURUSD",
  interval: "15",
  timezone: "Etc/UTC",
  theme: "dark",
  style: "1",
  locale: "en",
  allow_symbol_change: true,
  calendar: false,
  support_host: vendorOrigin,
});
