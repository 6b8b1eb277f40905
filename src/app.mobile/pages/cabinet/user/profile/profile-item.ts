/** A row of the settings list. */
export interface ProfileItem {
  /** Names the icon. */
  Type: string;
  Title: string;
  /** Not for this user. */
  Locked: boolean;
  ActionDelegate(event: Event): void;
}
