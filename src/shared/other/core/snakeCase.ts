/** "NotStarted" and "NOT-STARTED" as "not_started": exchanges spell what the app knows in ways of their own. */
export function snakeCase(name: unknown): string {
  return String(name)
    .replace(/([a-z])(?=[A-Z])/g, '$1_')
    .replaceAll(/[- ]/g, '_')
    .toLowerCase();
}
