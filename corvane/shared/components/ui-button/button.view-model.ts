/** A button or menu entry for an action of a document or a page. */
export class ButtonViewModel {
  Disabled: boolean;

  constructor(
    public Action: string,
    public Title: string,
    /** The position among the other buttons. The owner of the list sorts them. */
    public Order: number,
    public Style?: string,
    disabled?: boolean,
    public Counter?: number,
    public MetrikaGoalName?: string,
  ) {
    this.Disabled = !!disabled;
  }
}
