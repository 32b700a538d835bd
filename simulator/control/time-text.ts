/** "2026-01-07T09:15:00Z" */
export function timeText(time: Date): string {
  // Cuts "2026-01-07T09:15:00.000Z" after the seconds; milliseconds are dropped, not rounded.
  return `${time.toISOString().slice(0, 19)}Z`;
}
