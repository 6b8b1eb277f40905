/** A button of a confirmation. Without a handler it only closes the dialog. */
export class ActionButton {
  constructor(public title: string) {}

  onClick: () => void = () => {};
}
