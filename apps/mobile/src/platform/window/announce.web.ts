const host = document.createElement("div");
// Invisible, but not hidden: screen readers skip hidden elements.
host.style.cssText = "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)";
document.body.append(host);

// In a shadow tree: the page itself already holds the same words.
const heard = document.createElement("div");
heard.ariaLive = "polite";
host.attachShadow({ mode: "closed" }).append(heard);

export const announce = (text: string): void => {
  heard.textContent = text;
};
