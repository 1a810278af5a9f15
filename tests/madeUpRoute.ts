/** Lets a test's own stack name its screens freely: to the type check each is one without parameters. */
export function madeUpRoute(name: string): 'NotFound' {
  return name as 'NotFound';
}
