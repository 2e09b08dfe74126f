/** What a provider writes under a signal; {entry}, {stop} and {target} become the signal's levels. */
export const analyses: Record<string, { buy: string[]; sell: string[] }> = {
  northline: {
    buy: [
      "Asian low swept at 07:10, back above {entry} before the open. Stop under the sweep at {stop}. I close whatever is left at 12:00 London.",
      "Third touch of {entry} held. Frankfurt bought it, London usually follows. Below {stop} I am wrong.",
      "Cleanest chart of the four this morning: higher lows since 03:00. First target is Tuesday's high at {target}.",
      "Gap from Sunday closed at {entry} to the pip. No news until 13:30, enough room to {target}.",
    ],
    sell: [
      "Failed twice above {entry} during the Asian session. Stop over the second high at {stop}, target the untouched low at {target}.",
      "Data at 09:30 beat the forecast and price still fell. I sell the retest of {entry}.",
      "Yesterday's low became resistance at {entry}. Half comes off at {target}, the rest by noon.",
      "Range of 38 pips overnight, London broke it downwards. Back above {stop} the break was false.",
    ],
  },
  havlik: {
    buy: [
      "Old resistance at {entry}, now tested from above. Real yields are falling again. I give it room down to {stop}.",
      "Fourth red candle into support, volume drying up. Buyers sat at this price twice before. First target {target}.",
      "The weekly trend is up, so I only look for dips. This one ends at {entry} or it ends my week.",
    ],
    sell: [
      "The one case in which I sell: a spike through {entry} on thin holiday trade, no follow-up. Small size, stop {stop}.",
      "Dollar up, metals up: one of the two is wrong. Sell the bounce to {entry}, cover at {target}.",
    ],
  },
  okafor: {
    buy: [
      "Weekly close above the 20-week average, first retest at {entry}. If the week closes under {stop} I am out, no second guess.",
      "Funding is negative while spot is bid. That has been a good place to buy all year. Target {target}, and time.",
      "Third trade this month. The range low has held for ten weeks, the stop below it is {stop}.",
    ],
    sell: [
      "Open interest at a record, price stuck under {entry}. Somebody has to leave first. Target is the middle of the range at {target}.",
      "Lower high on the weekly chart. I sell the retest and stay away above {stop}.",
    ],
  },
  baek: {
    buy: [
      "Volume five times the average, price still flat. Entry {entry}, stop {stop}. Quarter size.",
      "Broke the line I drew on Monday. Can go to {target}, can go to zero. Quarter size.",
      "Large wallets stopped sending to exchanges two days ago. Out at {stop} without discussion.",
      "Second base after a fall of 40%. The first one failed at {target}, so that is where I sell.",
    ],
    sell: [
      "Everybody in the chat is long. Short from {entry}, stop {stop}, eighth of a size.",
      "Unlock on Thursday, 3% of supply. Target {target} before the crowd reads the calendar.",
    ],
  },
  kessler: {
    buy: [
      "Opening range broken upwards, pullback to {entry} on falling volume. Stop {stop}. If it isn't at {target} by lunch I close it.",
      "Gap down, no sellers after nine minutes. Gaps of this size close on two days out of three; {target} is the close.",
      "Breadth is good: three shares of four are above yesterday's close. Buy the first dip.",
    ],
    sell: [
      "Opened above the range, back inside after a quarter of an hour. That is a short with the stop at {stop}.",
      "New high without the banks. Selling {entry}, target the VWAP near {target}.",
      "Third push into {entry}, each one shorter. Flat before the minutes at 20:00.",
    ],
  },
  tallis: {
    buy: [
      "Operating margin up for the third quarter in a row, shares down 6% on guidance that is always cautious. Buying {entry}, wrong below {stop}.",
      "Free cash flow covers the buyback twice. The gap after the report was filled today at {entry}.",
      "Analysts cut targets after the price fell, not before. I take the other side, first target {target}.",
    ],
    sell: [
      "Receivables grow twice as fast as sales. The market hasn't read page 41 yet. Short under {entry}, stop {stop}.",
      "Beat by one cent, bought back shares to get there. Sell the pop, cover at {target}.",
    ],
  },
  benali: {
    buy: [
      "Stocks fell for the fifth week. If Wednesday's number shows a build, close this at once.",
      "Storage is under its five-year average and the maintenance season ends. Entry {entry}, stop {stop}.",
      "Colder forecast for the first half of the month. Storage is fine, fear isn't. Target {target}.",
    ],
    sell: [
      "Third build in a row and price still near {entry}. Any draw this week proves me wrong.",
      "The risk premium of last weekend is leaving. Short to {target}, stop {stop} over the Monday gap.",
      "Production is back at a record. I sell strength until the rig count turns.",
    ],
  },
  morishita: {
    buy: [
      "Importers sell yen before the 9:55 fix. In at {entry}, out at {target} or at 10:15.",
      "Round number defended twice this morning. Stop {stop}, no adding.",
      "Yields up four basis points in New York, the cross hasn't moved yet.",
    ],
    sell: [
      "After the fix the flow is gone. Short {entry}, target {target}.",
      "Ministry officials spoke at 8:30. Price near {entry} makes them nervous, and me too. Stop {stop}.",
      "Double top on the five-minute chart, 12 pips apart. Small and quick.",
    ],
  },
  lindqvist: {
    buy: [
      "Two deviations under the 60-day mean. It took nine days to come back last time. Stop {stop}, patience included.",
      "Nothing happened here for a week, and I like that. Buy {entry}, take {target}, repeat.",
      "Both central banks are on hold until next month. The low end of the range is a fair price.",
    ],
    sell: [
      "Upper end of a range that is four months old. Sell {entry}, mean is at {target}.",
      "Stretched by one surprise in the data. Such moves fade in a few days. Half a percent at risk, no more.",
    ],
  },
  ruales: {
    buy: [
      "Eleven quiet days. Today closed above {entry}. Stop in the middle of the range at {stop}.",
      "Range edge is {entry}. If the day closes back inside, I cancel, even in profit.",
      "Narrowest ten-day range of the year. These go far or fail within a day; the target is {target}.",
    ],
    sell: [
      "Closed under the range on the highest volume of the month. Short below {entry}.",
      "Same setup as always, other direction. Stop {stop}, target {target}, roughly three to one.",
    ],
  },
  vosloo: {
    buy: [
      "Exporters are sold out until next month and the funds are still short. Stop {stop}.",
      "The season favours buyers from this week on; it did in nine of the last twelve years. Sell the headline near {target}.",
      "Warehouses are at a six-month low. Slow trade, wide stop.",
    ],
    sell: [
      "Supply is good this year. The pressure lasts until the warehouses are full. Target {target}.",
      "The shortage didn't come. Everyone who bought it has to sell it back, starting at {entry}.",
    ],
  },
  conti: {
    buy: [
      "Strong tape, buying {entry}.",
      "Flag on the five-minute chart. Stop {stop}, quick one.",
      "Calls are flying. In.",
    ],
    sell: ["Looks heavy, short {entry}.", "Rejected at the high of the day. Target {target}."],
  },
  adeyemi: {
    buy: [
      "First candle after the release was noise. The second closed above {entry}, so I am in. Stop {stop}.",
      "Number was in line, the drop wasn't. Buying it back to {target}.",
    ],
    sell: [
      "Second candle confirmed the drop. Short {entry}, stop {stop} over the spike.",
      "Good news, no buyers. Target {target}.",
    ],
  },
};
