import figures from "./figures.json";

export interface Figures {
  traders: number;
  countries: number;
  signals: number;
  /** In percent, the average of the providers with closed signals. */
  win_rate: number;
}

/** The figures of the service when the site was built. */
export const builtFigures: Figures = figures;
