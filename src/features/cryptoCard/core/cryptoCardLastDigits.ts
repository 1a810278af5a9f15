/** The digits that tell a card from the user's others, of a full or a masked number. */
export function cryptoCardLastDigits(cardNumber: string): string {
  return cardNumber.replace(/\D/g, '').slice(-4);
}
