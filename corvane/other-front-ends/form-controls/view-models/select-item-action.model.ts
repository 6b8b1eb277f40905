/** An entry of a list that is a button and not an item to choose. */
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
