/** The tutor page is a window of its own and may take over a conversation. */
window.__xiwangStandalone = true;
