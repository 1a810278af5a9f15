/** In seconds, in milliseconds, which have more digits, or as a text such as "2025-03-17T10:15:30Z". */
const MOMENT =
  /((?:At|_at|[dD]ate|[tT]ime(?:stamp)?|[sS]ince|Activity|validTo|lastDeposit)"\s*:\s*)(?:(\d{10,}(?:\.\d+)?)|"(\d{4}-\d\d-\d\d[T ][\d:.]+)(Z|[+-][\d:]+)?")/g;

/** All other services count seconds. */
const COUNTS_MILLISECONDS = /^\/ai-trading\/|\/3ds|\/funding\/history\//;

const millisecondsOf = (figures: string) => Number(figures) * (Number(figures) < 1e11 ? 1000 : 1);

/** Has the moments of an answer in the unit of its service, in whatever form the exchange tells them. */
export function momentsTake(json: string, path = ''): string {
  const unit = COUNTS_MILLISECONDS.test(path) ? 1 : 1000;
  return json.replace(MOMENT, (found, name, figures, text, zone = 'Z') => {
    // Not every browser reads a date with a blank.
    const moment =
      (figures ? millisecondsOf(figures) : Date.parse(text.replace(' ', 'T') + zone)) / unit;
    return Number.isNaN(moment) ? found : name + moment;
  });
}
