import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';

/** A type of alert: its name for callers and its CSS class. */
export interface AlertType {
  Name: string;
  CssClass: string;
}

/** The first one is used for unknown names. */
export const universalAlertTypes: readonly AlertType[] = [
  { Name: 'default', CssClass: '' },
  { Name: 'error', CssClass: 'alert_error' },
  { Name: 'success', CssClass: 'alert_success' },
  { Name: 'attention', CssClass: 'alert_attention' },
];

export function findAlertType(types: readonly AlertType[], name: string | null | undefined): AlertType {
  return types.find(({ Name }) => Name === name) ?? types[0];
}

/** The common part of inline alerts that have a title and buttons of their own. */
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
