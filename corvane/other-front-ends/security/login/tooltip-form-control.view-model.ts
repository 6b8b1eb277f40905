/** A tooltip beside a field. */
export class TooltipFormControlViewModel {
  constructor(
    public Title: string,
    public Text: string,
  ) {}
}
