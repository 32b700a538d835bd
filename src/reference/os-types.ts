/** Families of operating systems. The names are looked for in a client's operating system, in capitals. */
export enum OsTypes {
  MAC,
  WINDOWS,
  IOS,
  ANDROID,
  LINUX,
}
