/** The user's earn plans on the main tab, which shows it only to those who have some. */
export function LiteMainEarnSection() {
  return null;
}
