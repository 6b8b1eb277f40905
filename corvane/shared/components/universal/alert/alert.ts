import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';

/** A look of an alert: the name that callers pass and the class that it gives. */
export interface AlertType {
  Name: string;
  CssClass: string;
}

/** The first is the fallback for any other name. */
export const universalAlertTypes: readonly AlertType[] = [
  { Name: 'default', CssClass: '' },
  { Name: 'error', CssClass: 'alert_error' },
  { Name: 'success', CssClass: 'alert_success' },
  { Name: 'attention', CssClass: 'alert_attention' },
];

export function findAlertType(types: readonly AlertType[], name: string | null | undefined): AlertType {
  return types.find(({ Name }) => Name === name) ?? types[0];
}

/** What every inline alert with a title and buttons of its own has. */
@Directive()
export class Alert {
  @Input() buttonInfo: string[] = [];
  @Input() title = '';
  @Input({ transform: booleanAttribute }) withClose = false;
  @Output() readonly firstButtonClicked = new EventEmitter<unknown>();
  @Output() readonly secondButtonClicked = new EventEmitter<unknown>();

  Type = universalAlertTypes[0];
  showAlert = true;

  @Input() set type(name: string | null | undefined) {
    this.Type = findAlertType(universalAlertTypes, name);
  }

  firstButtonClick(event?: unknown): void {
    this.firstButtonClicked.emit(event);
  }

  secondButtonClick(event?: unknown): void {
    this.secondButtonClicked.emit(event);
  }

  closeAlert(): void {
    this.showAlert = false;
  }
}
