/**
 * Browser storage that may be refused (private windows, full disks, blocked cookies).
 * A failed read counts as absent; a failed write reports false.
 */
const guarded = (area: () => Storage) => ({
  read(key: string): string | null {
    try {
      return area().getItem(key);
    } catch {
      return null; // refused storage holds nothing
    }
  },
  write(key: string, value: string): boolean {
    try {
      area().setItem(key, value);
      return true;
    } catch {
      return false;
    }
  },
  remove(key: string): boolean {
    try {
      area().removeItem(key);
      return true;
    } catch {
      return false;
    }
  },
  keys(): string[] {
    try {
      return Object.keys(area());
    } catch {
      return []; // refused storage holds nothing
    }
  },
});

export const localStore = guarded(() => window.localStorage);
export const sessionStore = guarded(() => window.sessionStorage);
