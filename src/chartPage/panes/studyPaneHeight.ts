export const STUDY_PANE_HEIGHT = 88;

/** The largest share of the chart's height that one study takes, and all of them together. */
const SHARE = { one: 0.22, all: 0.5 };

/** How high each of so many studies is: in a low chart they make way for the prices. */
export function studyPaneHeight(chartHeight: number, count: number): number {
  const share = Math.min(SHARE.one, SHARE.all / count);
  return Math.max(1, Math.min(STUDY_PANE_HEIGHT, Math.round(chartHeight * share)));
}
