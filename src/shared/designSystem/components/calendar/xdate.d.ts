// The calendar component's date type; only its table of names is used here.
declare module 'xdate' {
  const calendarDate: {
    locales: Record<string, object>;
    defaultLocale: string;
  };
  export default calendarDate;
}
