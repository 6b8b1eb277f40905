/** A connected crypto token. */
export class DeviceModel {
  constructor(
    public Id = '',
    public Name = '',
    /** Certificates contain this serial to identify their token. */
    public Serial = '',
  ) {}
}
