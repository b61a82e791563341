/** Stand-ins for the programs around the pages: the desktop host and the phone shell. */
import type { Page } from '@playwright/test';

declare global {
  interface Window {
    /** everything the page has posted to the desktop host */
    hostMessages: Record<string, unknown>[];
  }
}

/** Replies by message kind; each reply comes frozen and echoes the message's number. */
type HostReplies = Record<string, Record<string, unknown>>;

/** The page finds a desktop host that records messages and answers those that it knows. */
export async function installHost(page: Page, replies: HostReplies = {}): Promise<void> {
  await page.addInitScript(known => {
    const listeners: ((event: { data: unknown }) => void)[] = [];
    window.hostMessages = [];
    window.HostChannel = {
      postMessage(message) {
        const copy = structuredClone(message) as Record<string, unknown>;
        window.hostMessages.push(copy);
        const reply = known[String(copy.kind)];
        if (!reply) return;
        const data = Object.freeze({ ...reply, _seq: copy._seq });
        setTimeout(() => {
          for (const listener of listeners) listener({ data });
        });
      },
      addEventListener(_, listener) {
        listeners.push(listener);
      },
    };
  }, replies);
}

interface PhoneShellOptions {
  /** an older shell tells only its platform */
  platform?: string;
  insets?: { top?: number; bottom?: number; left?: number; right?: number };
}

/** The page runs inside the phone shell. */
export async function installPhoneShell(page: Page, options: PhoneShellOptions = {}): Promise<void> {
  await page.addInitScript(({ platform, insets }) => {
    window.PhoneShell = platform === undefined ? { isNative: () => true } : { platform };
    window.__ycInsets = insets;
  }, options);
}
