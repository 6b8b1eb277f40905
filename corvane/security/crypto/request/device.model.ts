/** A connected crypto token. */
export class DeviceModel {
  constructor(
    public Id = '',
    public Name = '',
    /** Certificates name their token by it. */
    public Serial = '',
  ) {}
}
