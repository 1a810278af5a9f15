/** Moments in figures of at least so many digits, or as texts such as "2025-03-17T10:15:30Z". */
const momentsOf = (digits: number) =>
  new RegExp(
    String.raw`((?:At|_at|[dD]ate|[tT]ime|[tT]imestamp|[sS]ince|Activity|validTo|lastDeposit)"\s*:\s*)(?:(\d{${digits},}(?:\.\d+)?)|"(\d{4}-\d\d-\d\d)[T ](\d\d:[\d:.]+)(Z|[+-][\d:]+)?")`,
    'g',
  );

/** All other services count seconds, which have fewer than 12 digits. */
const COUNTS_MILLISECONDS = /^\/ai-trading\/|\/3ds|\/funding\/history\//;
const OTHER = momentsOf(12);
const ALL = momentsOf(9);

/**
 * Reads the moments of an answer, whether they are told in seconds, milliseconds or texts: each becomes a
 * figure in the unit of its service.
 */
export function momentsTake(json: string, path = ''): string {
  const isExact = COUNTS_MILLISECONDS.test(path);
  return json.replace(isExact ? ALL : OTHER, (found, name, figures, day, clock, zone = 'Z') => {
    const told = Number(figures ?? Date.parse(`${day}T${clock}${zone}`));
    const milliseconds = told < 1e11 && figures ? told * 1000 : told;
    return Number.isNaN(told) ? found : name + (isExact ? milliseconds : milliseconds / 1000);
  });
}
