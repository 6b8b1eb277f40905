/*
 * Models the claim that turns push notices on or off for a device. `fromDto` copies the server's
 * fields and then derives the title from the action, so a model that hasn't read a DTO keeps the
 * general title from the constructor. `IsConnection` is computed from `Action` on each read and
 * also serves the claim's view.
 */
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

interface PushInformDto {
  employeeId?: string;
  /** "1" connects, "0" disconnects. */
  action?: string | number;
  deviceId?: string;
  deviceName?: string;
  deviceIdOld?: string;
  deviceNameOld?: string;
  status?: string;
}

/** A claim to start or stop push notices on a device. */
export class PushInformCreateOrderModel extends ServiceOrderModel {
  EmployeeId?: string;
  Action?: string | number;
  DeviceId?: string;
  DeviceName?: string;
  /** The device that the new one replaces. */
  DeviceIdOld?: string;
  DeviceNameOld?: string;
  StatusCode?: string;

  constructor() {
    super(DocumentTypes.doc_push_notify, 'Заявление на подключение/отключение PUSH-уведомлений');
    this.offActions = [DocumentActions.create, DocumentActions.update, DocumentActions.cancel];
  }

  get IsConnection(): boolean {
    // Comparing as text accepts both '1' and the number 1.
    return String(this.Action) === '1';
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { action, deviceId, deviceIdOld, deviceName, deviceNameOld, employeeId, status } = dto as PushInformDto;
    this.EmployeeId = employeeId;
    this.Action = action;
    this.DeviceId = deviceId;
    this.DeviceName = deviceName;
    this.DeviceIdOld = deviceIdOld;
    this.DeviceNameOld = deviceNameOld;
    this.StatusCode = status;
    // Runs after the base has read the DTO, so a date found there is kept and today only fills a
    // gap.
    this.DocDate ??= getBankToday();
    // Needs `Action`, which is why it comes after the assignments above.
    this.Title = this.IsConnection ? 'Подключение push-уведомлений' : 'Отключение push-уведомлений';
  }

  override toDto(noDocType = false): object {
    const { Action: action, DeviceId: deviceId, DeviceName: deviceName, EmployeeId: employeeId } = this;
    // The replaced device and the status are only read, never sent. The claim's own keys come last
    // and win over equal keys from the base.
    return { ...super.toDto(noDocType), employeeId, action, deviceId, deviceName };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // A plain truth test would drop the number 0, which means disconnection. Only undefined and
    // the empty text count as no action.
    const hasAction = this.Action !== undefined && this.Action !== '';
    return super.createDetailsTable([
      ['Тип', hasAction ? (String(this.Action) === '0' ? 'Отключение' : 'Подключение') : undefined],
      ['Устройство', this.DeviceName],
    ]);
  }
}
