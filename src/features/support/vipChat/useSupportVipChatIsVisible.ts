/** Whether the user has the VIP chat. It has no screens yet, so nobody does. */
export function useSupportVipChatIsVisible(): boolean {
  return false;
}
