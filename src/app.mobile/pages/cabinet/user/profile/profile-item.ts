/** A row of the settings list. */
export interface ProfileItem {
  /** The name of the icon. */
  Type: string;
  Title: string;
  /** Not available to this user. */
  Locked: boolean;
  ActionDelegate(event: Event): void;
}
