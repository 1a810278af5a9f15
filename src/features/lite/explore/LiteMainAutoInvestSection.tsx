/** The user's auto-invest plans on the main tab, which shows it only to those who have some. */
export function LiteMainAutoInvestSection() {
  return null;
}
