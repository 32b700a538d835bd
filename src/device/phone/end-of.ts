import type { PluginListenerHandle } from '@capacitor/core';

/** Takes a plug-in's listener away, also one that the plug-in is only about to get. */
export function endOf(listening: Promise<PluginListenerHandle>): () => void {
  return () => void listening.then((handle) => handle.remove());
}
