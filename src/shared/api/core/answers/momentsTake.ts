// Exchanges tell moments in seconds, in milliseconds or as texts. Here they are figures in the unit of their
// service, by the names of their fields. Days without an hour, and what is no date, stay what they are.
/** In seconds, in milliseconds, which have more digits, or as a text such as "2025-03-17T10:15:30Z". */
const MOMENT =
  /((?:At|_at|[dD]ate|[tT]ime(?:stamp)?|[sS]ince|Activity|validTo|lastDeposit)"\s*:\s*)(?:(\d{10,}(?:\.\d+)?)|"(\d{4}-\d\d-\d\d[T ][\d:.]+)(Z|[+-][\d:]+)?")/g;

/** All other services count seconds. */
const COUNTS_MILLISECONDS = /^\/ai-trading\/|\/3ds|\/funding\/history\//;

/** What has fewer digits counts seconds. */
const MILLISECONDS = 1e11;

/** Has the moments of an answer in the unit of its service, in whatever form the exchange tells them. */
export function momentsTake(json: string, path = ''): string {
  const unit = COUNTS_MILLISECONDS.test(path) ? 1 : 1000;
  return json.replace(MOMENT, (found, name, figures, text, zone = 'Z') => {
    const isSeconds = Number(figures) < MILLISECONDS;
    if (isSeconds && unit === 1000) return found;
    // Not every browser reads a date with a blank.
    const time = figures ?? Date.parse(text.replace(' ', 'T') + zone);
    const moment = isSeconds ? figures * 1000 : time / unit;
    return Number.isNaN(moment) ? found : name + moment;
  });
}
