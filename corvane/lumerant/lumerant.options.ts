/*
 * Keeps the settings of the rating service in one shared instance, which LumerantService reads at
 * each call, so a later change takes effect at once. Settings are merged: what a new set leaves
 * out keeps its former value.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface ILumerantOptions {
  offerUrl?: string;
  tariffsUrl?: string;
  enableFinCheck?: boolean;
}

export class LumerantOptions {
  private _offerUrl?: string;
  private _tariffsUrl?: string;
  private _enableFinCheck?: boolean;

  constructor(options?: ILumerantOptions | null) {
    this.setOptions(options);
  }

  /** Nothing here reads it. */
  get offerUrl(): string | undefined {
    return this._offerUrl;
  }

  /** Nothing here reads it. */
  get tariffsUrl(): string | undefined {
    return this._tariffsUrl;
  }

  /** The bank rates payments before they are sent. */
  get enableFinCheck(): boolean | undefined {
    return this._enableFinCheck;
  }

  setOptions(options?: ILumerantOptions | null): void {
    // An empty address counts as not given, so an address can be replaced but not cleared.
    this._offerUrl = options?.offerUrl || this._offerUrl;
    this._tariffsUrl = options?.tariffsUrl || this._tariffsUrl;
    this._enableFinCheck = flagOr(this._enableFinCheck, options?.enableFinCheck);
  }
}

/**
 * The shared instance is created while this class is being defined, so LumerantOptions must be
 * declared above it.
 */
export class LumerantModuleOptions {
  static readonly instance = new LumerantModuleOptions();
  /** Nothing here reads it. */
  static readonly EnablePermission = false;

  readonly lumerantOptions = new LumerantOptions();

  static setOptions(options?: ILumerantOptions | null): void {
    LumerantModuleOptions.instance.setOptions(options);
  }

  setOptions(options?: ILumerantOptions | null): void {
    if (options) this.lumerantOptions.setOptions(options);
  }
}
