const weekdays: Record<string, string | undefined> = {
  星期一: 'Mon',
  星期二: 'Tues',
  星期三: 'Wed',
  星期四: 'Thurs',
  星期五: 'Fri',
  星期六: 'Sat',
  星期天: 'Sun',
  星期日: 'Sun',
  星期七: 'Sun',
};
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** A Chinese date or weekday in English: "2019年3月5日" is "Mar 5, 2019". Empty for what is neither. */
export function formatDate(text?: string): string {
  if (!text) return '';
  const [, year, month, day] =
    /^(?:(\d{4})-)?(\d{1,2})-(\d{1,2})$/.exec(text.replace('年', '-').replace('月', '-').replace('日', '')) ??
    [];
  if (!month) return weekdays[text] ?? '';
  return `${months[Number(month) - 1]} ${Number(day)}${year ? `, ${year}` : ''}`;
}
