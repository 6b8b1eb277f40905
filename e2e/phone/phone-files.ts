/**
 * Keeps a simulated phone's files in memory, keyed by their full address, and answers the app's
 * file calls from them. Each call's directory and path are first turned into one encoded address,
 * which then serves as the key for both files and folders. Journeys and other plugins can also
 * read and write by address directly, without the checks that the app's own calls meet.
 */
type Options = Record<string, string>;

const cache = 'file:///cache/';
const documents = 'file:///documents/';

/** The phone's storage as the plugin for files shows it: a path leads to an address, in which blanks are encoded. */
export class PhoneFiles {
  /**
   * Only `copy` looks at this: when false, copying an existing file fails, while `writeFile` still
   * succeeds.
   */
  hasRoom = true;

  private readonly _contents = new Map<string, Buffer>();
  private readonly _folders = new Set<string>();

  /** The paths of the files in the app's cache folder. */
  get cached(): string[] {
    return this._below(cache);
  }

  /** The paths of the files that the user has saved in the phone's documents. */
  get saved(): string[] {
    return this._below(documents);
  }

  has(address: string): boolean {
    return this._contents.has(address);
  }

  read(address: string): Buffer | undefined {
    return this._contents.get(address);
  }

  /**
   * Registers the parent folder itself, so a download needs no earlier `mkdir`, unlike `_create`.
   */
  write(address: string, content: Buffer): void {
    this._folders.add(getFolder(address));
    this._contents.set(address, content);
  }

  answer(method: string, options: Options): { value?: unknown; code?: string } {
    const address = toAddress(options['directory'], options['path'] ?? options['from']);
    const content = this._contents.get(address);
    switch (method) {
      case 'getUri':
        return { value: { uri: address } };
      case 'mkdir':
        if (this._folders.has(address)) return { code: 'OS-PLUG-FILE-0010' };
        this._folders.add(address);
        return {};
      case 'rmdir':
        return this._remove(address);
      case 'writeFile':
        return this._create(address, Buffer.from(options['data'], options['encoding'] ? 'utf8' : 'base64'));
    }
    // An empty file passes, since a Buffer of length 0 is still truthy; only an unknown address
    // fails here.
    if (!content) return { code: 'OS-PLUG-FILE-0008' };
    switch (method) {
      case 'stat':
        return { value: { name: options['path'].split('/').pop(), type: 'file', size: content.length, uri: address } };
      case 'readFile':
        return { value: { data: content.toString(options['encoding'] ? 'utf8' : 'base64') } };
      case 'deleteFile':
        this._contents.delete(address);
        return {};
      case 'copy':
        return this.hasRoom ? this._create(toAddress(options['toDirectory'], options['to']), content) : { code: 'OS-PLUG-FILE-0013' };
      default:
        return { code: 'UNIMPLEMENTED' };
    }
  }

  private _create(address: string, content: Buffer) {
    if (!this._folders.has(getFolder(address))) return { code: 'OS-PLUG-FILE-0011' };
    this.write(address, content);
    return { value: { uri: address } };
  }

  private _remove(folder: string) {
    if (!this._folders.delete(folder)) return { code: 'OS-PLUG-FILE-0008' };
    for (const address of this._contents.keys()) if (address.startsWith(`${folder}/`)) this._contents.delete(address);
    return {};
  }

  private _below(folder: string): string[] {
    return [...this._contents.keys()]
      .filter((address) => address.startsWith(folder))
      .map((address) => decodeURI(address.slice(folder.length)));
  }
}

const getFolder = (address: string) => address.replace(/\/[^/]*$/, '');

function toAddress(directory: string | undefined, path: string): string {
  return (directory === 'DOCUMENTS' ? documents : cache) + encodeURI(path);
}
