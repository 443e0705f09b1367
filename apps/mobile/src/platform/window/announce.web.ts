const host = document.createElement("div");
// In sight of nobody, yet not hidden: what is hidden isn't read out.
host.style.cssText = "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)";
document.body.append(host);

// In a tree of its own: on the page these words stand already.
const heard = document.createElement("div");
heard.ariaLive = "polite";
host.attachShadow({ mode: "closed" }).append(heard);

export const announce = (text: string): void => {
  heard.textContent = text;
};
