import "./page.ts";
import "../src/main.ts";
