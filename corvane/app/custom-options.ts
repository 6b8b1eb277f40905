type FreeOptions = Record<string, unknown>;

/** Options without a class of their own. While none are set, each option is an empty text. */
export class CustomSrcOptions {
  static readonly Instance = new CustomSrcOptions();

  private _options?: FreeOptions;
  private _properties?: FreeOptions;

  static setOptions(options?: FreeOptions): void {
    CustomSrcOptions.Instance.setOptions(options);
  }

  setOptions(options?: FreeOptions): void {
    if (!options) return;
    const properties = options['properties'] as FreeOptions | undefined;
    this._options = this._options ? Object.assign(this._options, options) : options;
    if (properties) this._properties = this._properties ? Object.assign(this._properties, properties) : properties;
  }

  getProperties(key: string): unknown {
    return this._options ? this._options[key] : '';
  }

  /** Reads an option of the group `properties`. */
  getNormalProperties(key: string): unknown {
    return this._properties ? this._properties[key] : '';
  }
}
