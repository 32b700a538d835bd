/** The app's own line icons: the inside of an svg on a 24 px grid gets its frame. */
export const lineIcon = (drawing: string) =>
  `data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24' fill='none' stroke='currentColor' stroke-width='1.8' stroke-linecap='round' stroke-linejoin='round'>${drawing}</svg>`;

/** The drawing that the sign-in page shows on a phone. */
export const fingerprint = `<path d='M5.6 5.8a8.6 8.6 0 0 1 15.1 5.6c.1 1.8-.1 3.6-.6 5.3M5 19c.9-2.3 1.2-4.6 1.2-7a6.1 6.1 0 0 1 9.4-5.2M7.8 20.8c1-2.8 1.4-5.7 1.4-8.8a3 3 0 0 1 6 0c0 3-.1 5.8-.6 8.6M12.2 12c0 3.3-.2 6.3-.9 9.2M18.3 10.2c.3 3.3.1 6.4-.6 9.4M3.9 8.9c-.5 2-.6 4-.9 6.2'/>`;
