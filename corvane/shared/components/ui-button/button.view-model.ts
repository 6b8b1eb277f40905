/** A button, or an entry of a menu, that stands for an action of a document or a page. */
export class ButtonViewModel {
  Disabled: boolean;

  constructor(
    public Action: string,
    public Title: string,
    /** The place among its siblings; whoever owns the list sorts it. */
    public Order: number,
    public Style?: string,
    disabled?: boolean,
    public Counter?: number,
    public MetrikaGoalName?: string,
  ) {
    this.Disabled = !!disabled;
  }
}
