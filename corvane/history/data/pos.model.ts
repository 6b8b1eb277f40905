/**
 * Turns the server's camelCase terminal data into a model with the same texts, unparsed. `fromDto`
 * overwrites each field, so one that is missing in the data becomes undefined, and `Coordinates`
 * falls back to an empty object, which lets readers take `Latitude` without a check.
 */
export interface PosDto {
  terminalId?: string;
  mcc?: string;
  name?: string;
  coordinates?: { latitude?: number; longitude?: number };
  trnType?: string;
  approvalCode?: string;
  merchantId?: string;
}

/** The terminal at which a card was used. */
export class PosModel {
  TerminalId?: string;
  Mcc?: string;
  Name?: string;
  Coordinates: { Latitude?: number; Longitude?: number } = {};
  TrnType?: string;
  ApprovalCode?: string;
  MerchantId?: string;

  constructor(data?: PosDto | null) {
    if (data) this.fromDto(data);
  }

  fromDto({ terminalId, mcc, name, coordinates, trnType, approvalCode, merchantId }: PosDto): void {
    this.TerminalId = terminalId;
    this.Mcc = mcc;
    this.Name = name;
    this.Coordinates = coordinates ? { Latitude: coordinates.latitude, Longitude: coordinates.longitude } : {};
    this.TrnType = trnType;
    this.ApprovalCode = approvalCode;
    this.MerchantId = merchantId;
  }
}
