export interface OtpTokenDto {
  id: string;
  serial: string;
}

/** One of the user's devices that show one-time codes. */
export class OtpTokenModel {
  Id: string;
  Serial: string;

  constructor({ id, serial }: OtpTokenDto) {
    this.Id = id;
    this.Serial = serial;
  }
}
