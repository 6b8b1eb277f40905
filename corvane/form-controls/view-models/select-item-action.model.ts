/** An entry that a list shows beside its items, to be tapped rather than chosen. */
export class SelectItemActionModel {
  Name: string;
  Icon: string;
  OnClick: () => void;

  constructor({ name, icon, onClick }: { name: string; icon: string; onClick: () => void }) {
    this.Name = name;
    this.Icon = icon;
    this.OnClick = onClick;
  }
}
